Pod::Spec.new do |s|
  s.name = 'Faces'
  s.version = '1.0.0'
  s.summary = 'Finds the faces on a picture.'
  s.license = 'UNLICENSED'
  s.author = 'Zelto'
  s.homepage = 'https://www.zelto.example'
  s.source = { git: '' }
  s.platforms = { :ios => '16.4' }
  s.swift_version = '5.9'
  s.static_framework = true
  s.source_files = '*.swift'
  s.pod_target_xcconfig = { 'DEFINES_MODULE' => 'YES' }
  s.dependency 'ExpoModulesCore'
end
